import type { LocalFile } from './localFile';

/** React Native streams the file from its address. */
export async function appendFile(form: FormData, name: string, file: LocalFile): Promise<void> {
  form.append(name, file as unknown as Blob);
}
