import { screen } from '@/screens/Coaching';

export default screen('ResourceSearchScreen');
