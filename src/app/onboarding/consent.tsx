import { screen } from '@/screens/Account';

export default screen('ConsentScreen');
