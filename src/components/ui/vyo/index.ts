export { VyoHeading } from './vyoHeading';
export { VyoMessage, type VyoMessageProps } from './vyoMessage';
export { type VyoMood, VyoPicture } from './vyoPicture';
