let isDeliberate = false;

/** Says that the app is about to take the sheet away itself: the request for it stays open. */
export function markVyoDisclaimerDeliberateRemoval(): void {
  isDeliberate = true;
}

export function clearVyoDisclaimerDeliberateRemoval(): void {
  isDeliberate = false;
}

export function consumeVyoDisclaimerDeliberateRemoval(): boolean {
  const wasDeliberate = isDeliberate;
  isDeliberate = false;
  return wasDeliberate;
}
