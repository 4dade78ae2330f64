export type ShimmerTextProps = { children: string; className?: string };
