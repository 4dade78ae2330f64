import type { PrimingRequest } from '@/services/permissions/primingStore';
import { usePrimingStore } from '@/services/permissions/primingStore';

/** How far the student has come on one mounted sheet. */
export interface PrimingProgress {
  /** What the feature that asked is going to be told; decided once. */
  result?: boolean;
  /** "Allow" has been pressed on this face. */
  isRequested: boolean;
  hasOpenedSettings: boolean;
  hasLeft: boolean;
}

/** A request keeps its resolver while it changes its face. */
export const isStillPending = ({ resolve }: PrimingRequest) =>
  usePrimingStore.getState().pending?.resolve === resolve;
