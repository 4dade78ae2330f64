export { TrackingGateScreen as default } from '@/screens/Permissions/trackingGateScreen';
