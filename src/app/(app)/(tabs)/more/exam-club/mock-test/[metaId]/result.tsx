import { screen } from '@/screens/ExamClub';

export default screen('MockTestResultRouteScreen');
