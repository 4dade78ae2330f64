import { lessonScreen } from '@/screens/LiveCourses';

export default lessonScreen('LessonDetailScreen');
