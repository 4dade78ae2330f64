export { ChatStressScreen } from './chatStress/chatStressScreen';
export { DevMenuScreen } from './devMenuScreen';
export { UpdateTools } from './everywhere/updateTools';
