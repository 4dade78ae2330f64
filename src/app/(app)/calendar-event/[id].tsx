import { screen } from '@/screens/Calendar';

export default screen('EventSheetScreen');
