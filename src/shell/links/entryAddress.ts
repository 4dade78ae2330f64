import { linkPath } from '@/services/links/linkPath';
import { namedOnce } from '@/services/links/namedOnce';
import { withHonestTitle } from '@/services/links/pageLink';
import { withoutActing } from './actingScreens';

/** By the name of its group in brackets, which no link needs, a screen has a second address. */
const namesGroup = (address: string) => /^[^?#]*\(/.test(address);

/** Where a browser begins that was sent to an address: any web site can have linked to it. */
export function entryAddress(address: string): string {
  const path = linkPath(address);
  const entry = withHonestTitle(withoutActing(namedOnce(path)));
  return entry === path && !namesGroup(address) ? address : entry;
}
