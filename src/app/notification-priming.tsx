export { NotificationPermissionScreen as default } from '@/screens/Notifications/notificationPermissionScreen';
