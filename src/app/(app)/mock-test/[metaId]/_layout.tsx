import { answerScreen } from '@/screens/ExamClub';

export default answerScreen('MockTestEntryLayout');
