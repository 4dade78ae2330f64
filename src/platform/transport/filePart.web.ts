import { files } from '@/platform/files';
import type { LocalFile } from './localFile';

export async function appendFile(form: FormData, name: string, file: LocalFile): Promise<void> {
  const content = await (await fetch(files.displayAddress(file.uri))).blob();
  form.append(name, new Blob([content], { type: file.type }), file.name);
}
