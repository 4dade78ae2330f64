export { BreakdownCard, type BreakdownCardData, type BreakdownCardProps } from './breakdownCard';
export {
  type DistributionSegment,
  DistributionStrip,
  distributionStripColor,
} from './distributionStrip';
