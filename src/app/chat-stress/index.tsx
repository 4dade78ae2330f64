import { screen } from '@/screens/DevMenu';

export default screen('ChatStressScreen');
