export { browserStackHeader as stackHeader } from './browserHeader';
