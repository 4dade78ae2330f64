export { BookingConfirmScreen } from './booking/bookingConfirmScreen';
export { BookingScreen } from './booking/bookingScreen';
export { CoachIntroScreen } from './match/coachIntroScreen';
export { CoachMatchingScreen } from './match/coachMatchingScreen';
export { CoachMessagesScreen } from './messages/coachMessagesScreen';
export { NoteDetailScreen } from './notes/noteDetailScreen';
export { NotesScreen } from './notes/notesScreen';
export { CoachingPreferencesScreen } from './preferences/coachingPreferencesScreen';
