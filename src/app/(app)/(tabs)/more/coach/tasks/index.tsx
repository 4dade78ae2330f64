import { screen } from '@/screens/Tasks';
import { hostedTab } from '@/shell/tabs/hostedTab';

export default hostedTab('tasks', screen('TasksScreen'));
