export { VyoMessage, type VyoMessageProps } from './vyoMessage';
export { type VyoMood, VyoPicture } from './vyoPicture';
