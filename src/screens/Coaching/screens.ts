export { CoachMessagesScreen } from './messages/coachMessagesScreen';
