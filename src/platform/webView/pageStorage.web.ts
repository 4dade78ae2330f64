/** What pages in a frame store belongs to the browser, which lets no other page remove it. */
export function clearPageStorage(): void {}
