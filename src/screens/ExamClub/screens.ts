export { MockTestActionSheetScreen } from './actionSheet/mockTestActionSheetScreen';
export { SchoolExamsScreen } from './schoolExams/schoolExamsScreen';
export { MockTestSetListScreen } from './setList/mockTestSetListScreen';
