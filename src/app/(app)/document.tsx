import { screen } from '@/screens/Documents';

export default screen('DocumentViewerScreen');
