import { decodeText } from '@/utils/decodeText';
import { baseNameOf } from '@/utils/fileNames';

export type MaterialKind = 'pdf' | 'generic';

const LONGEST_TITLE = 80;
const EXTENSION = /\.([a-z\d]{1,8})$/i;

/** Without what no file system or folder picker takes in a name. */
const clean = (text: string) =>
  text
    .replace(/[\p{Cc}\\/:*?"<>|]/gu, '')
    .replace(/\s+/g, ' ')
    .trim();

function baseOfTitle(title: string, extension: string): string {
  const text = clean(title);
  const ending = `.${extension}`;
  const base = text.toLowerCase().endsWith(ending) ? text.slice(0, -ending.length).trim() : text;
  const isHalved = /[\uD800-\uDBFF]$/;
  return base.slice(0, LONGEST_TITLE).replace(isHalved, '').trim();
}

function baseOfAddress(address: string): string {
  return clean(decodeText(baseNameOf(address))).replace(EXTENSION, '');
}

/** The name under which a material is saved: its title if it has one, else what its address says. */
export function materialFileName(title: string, address: string, kind: MaterialKind): string {
  const found = EXTENSION.exec(baseNameOf(address))?.[1]?.toLowerCase();
  const extension = found ?? (kind === 'generic' ? 'bin' : 'pdf');
  const base = baseOfTitle(title, extension) || baseOfAddress(address) || 'material';
  return `${base}.${extension}`;
}
