export { OpenChat as ChatLayout } from './openChat';
