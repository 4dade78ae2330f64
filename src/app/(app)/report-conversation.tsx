export { ReportConversationSheetScreen as default } from '@/screens/Conversations/chat/report/reportConversationSheetScreen';
