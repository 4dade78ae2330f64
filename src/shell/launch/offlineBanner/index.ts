export { OfflineBanner } from './offlineBanner';
export { OfflineBannerHost } from './offlineBannerHost';
export { offlineBannerRestingBottom, offlineBannerVariantFor } from './placement';
