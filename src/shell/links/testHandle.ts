import { type Href, router } from 'expo-router';
import { useNavigationLockStore } from '@/data/app/navigationLockStore';
import { registerTestHandle } from '@/platform/testHandle';
import { redirectSystemPath } from './redirectSystemPath';

/** What the phone does with a link that arrives while the app runs. Browsers hand over none. */
function openSystemLink(link: string): void {
  const path = redirectSystemPath({ path: link, initial: false });
  if (path) router.navigate(path as Href);
}

const { acquire: startWork, release: endWork } = useNavigationLockStore.getState();

registerTestHandle('links', { open: openSystemLink, startWork, endWork });
