import { screen } from '@/screens/DevMenu';

export default screen('DevMenuScreen');
