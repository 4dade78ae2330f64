/** Loaded when the clipboard is first used: it doesn't belong into the app's start. */
const clipboard = (): typeof import('expo-clipboard') => require('expo-clipboard');

const DATA_HEADER = /^data:image\/\w+;base64,/;

/** The copied picture as a PNG in Base64; nothing when there is none. */
export async function readCopiedImage(): Promise<string | undefined> {
  const image = await clipboard().getImageAsync({ format: 'png' });
  return image?.data.replace(DATA_HEADER, '');
}

export async function copyText(text: string): Promise<void> {
  await clipboard().setStringAsync(text);
}
