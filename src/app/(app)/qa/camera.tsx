export { QACameraScreen as default } from '@/screens/Conversations/question/flow/qaCameraScreen';
