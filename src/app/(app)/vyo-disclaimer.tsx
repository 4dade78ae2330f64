export { VyoDisclaimerSheetScreen as default } from '@/screens/Conversations/chat/disclaimer/vyoDisclaimerSheetScreen';
