/** What a control says of itself after its name: the phone's screen reader takes it as it is. */
export const useSpokenHint = (hint: string | undefined) => ({ accessibilityHint: hint });
