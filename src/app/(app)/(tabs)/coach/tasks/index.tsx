export { CoachHostedTasksScreen as default } from '@/shell/tabs/coachHostedTab';
