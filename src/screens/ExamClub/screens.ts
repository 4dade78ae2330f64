export { MockTestActionSheetScreen } from './actionSheet/mockTestActionSheetScreen';
export { MockTestClubHubScreen } from './hub/mockTestClubHubScreen';
export { SchoolExamsScreen } from './schoolExams/schoolExamsScreen';
export { MockTestSetListScreen } from './setList/mockTestSetListScreen';
