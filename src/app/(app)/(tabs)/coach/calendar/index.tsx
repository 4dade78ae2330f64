export { CoachHostedCalendarScreen as default } from '@/shell/tabs/coachHostedTab';
