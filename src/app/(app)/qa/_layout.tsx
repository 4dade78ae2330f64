export { QALayout as default } from '@/screens/Conversations/question/flow/qaLayout';
