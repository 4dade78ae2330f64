export { QACropScreen as default } from '@/screens/Conversations/question/flow/qaCropScreen';
