export { useAndroidKeyboardHeight } from '@/utils/react/useAndroidKeyboardHeight';
export { InputOTP, type InputOTPProps } from './inputOTP';
export { InputOTPGroup, InputOTPSeparator, InputOTPSlot } from './slots';
export type { OTPA11yLabels } from './state';
