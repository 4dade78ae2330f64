/** Answers true when it has dealt with the press; otherwise the next older listener is asked. */
export type HardwareBackListener = () => boolean;

/** Listens to the phone's back key, newest listener first. Returns the end of the subscription. */
export type SubscribeHardwareBack = (listener: HardwareBackListener) => () => void;
