export { BookingConfirmScreen } from './booking/bookingConfirmScreen';
export { BookingScreen } from './booking/bookingScreen';
export { CoachMessagesScreen } from './messages/coachMessagesScreen';
