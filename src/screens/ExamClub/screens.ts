export { MockTestActionSheetScreen } from './actionSheet/mockTestActionSheetScreen';
export { MockTestClubHubScreen } from './hub/mockTestClubHubScreen';
export { MockTestAnalysisRouteScreen } from './results/analysis/mockTestAnalysisBody';
export { MockTestResultRouteScreen } from './results/reportCard/mockTestResultRouteScreen';
export { SchoolExamsScreen } from './schoolExams/schoolExamsScreen';
export { MockTestSetListScreen } from './setList/mockTestSetListScreen';
