export { TrackingGateScreen as default } from '@/shell/permissions/trackingGateScreen';
