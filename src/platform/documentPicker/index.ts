export interface PickedDocument {
  uri: string;
  name: string;
  mediaType?: string;
  /** In bytes. */
  size?: number;
}

/** Loaded with the first pick: it doesn't belong into the app's start. */
const documentPicker = (): typeof import('expo-document-picker') => require('expo-document-picker');

/** Copies of the files that the student picks; none when they pick none. */
export async function pickDocuments(): Promise<PickedDocument[]> {
  const { assets } = await documentPicker().getDocumentAsync({
    multiple: true,
    copyToCacheDirectory: true,
  });
  return (assets ?? []).map(({ uri, name, mimeType, size }) => ({
    uri,
    name,
    mediaType: mimeType || undefined,
    size,
  }));
}
