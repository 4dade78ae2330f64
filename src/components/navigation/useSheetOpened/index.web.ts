import { useMountEffect } from '@/utils/react/useMountEffect';

/** The browser's sheets never tell that they have come up, but can't fail to. */
export const useSheetOpened = (onOpened: () => void): void => useMountEffect(onOpened);
