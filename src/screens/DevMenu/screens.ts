export { ChatStressScreen } from './chatStress/chatStressScreen';
export { DevMenuScreen } from './devMenuScreen';
