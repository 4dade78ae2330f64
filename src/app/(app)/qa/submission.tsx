export { QASubmissionScreen as default } from '@/screens/Conversations/question/submission/qaSubmissionScreen';
