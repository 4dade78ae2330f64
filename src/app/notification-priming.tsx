export { NotificationPermissionScreen as default } from '@/shell/notifications/notificationPermissionScreen';
