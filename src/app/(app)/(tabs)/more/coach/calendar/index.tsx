import { screen } from '@/screens/Calendar';
import { hostedTab } from '@/shell/tabs/hostedTab';

export default hostedTab('calendar', screen('CoachCalendarScreen'));
