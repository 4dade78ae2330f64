export { DayStrip } from './dayStrip';
export { WeekHeader } from './weekHeader';
export { WeekNavigator, WeekNavigatorTitlePlaceholder } from './weekNavigator';
