interface RemovingAction {
  type: string;
  source?: string;
}

/**
 * Whether it was the student who removed a sheet, rather than the app.
 * @param backPressedAt when the back key was last pressed, in milliseconds since the epoch
 */
export type IsDismissal = (
  action: RemovingAction,
  routeKey: string,
  backPressedAt: number,
) => boolean;
