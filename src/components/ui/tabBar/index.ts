export { TabBar, type TabBarProps } from './tabBar';
export type { TabBarItem } from './tabBarTab';
