export {
  REFRESH_COPY_DELAY_MS,
  useHeldPast as useDelayedFlag,
} from '@/utils/react/useHeldPast';
export { SessionBookingFooter } from './footer';
export { type SessionBookingHost, SessionBookingHostBand } from './hostBand';
export { BookingStatusView } from './statusView';
