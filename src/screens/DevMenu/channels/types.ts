export interface ChannelChoice {
  onSelect: (channel: string, updateId?: string) => void;
  /** While a bundle is being applied, no other can be chosen. */
  disabled: boolean;
}
