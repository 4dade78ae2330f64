import { screen } from '@/screens/LiveCourses';

export default screen('ProgramSectionListScreen');
