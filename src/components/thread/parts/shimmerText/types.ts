export type ShimmerTextProps = { text: string; className?: string };
