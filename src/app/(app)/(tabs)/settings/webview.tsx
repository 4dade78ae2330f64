import { screen } from '@/screens/Settings';

export default screen('WebViewScreen');
