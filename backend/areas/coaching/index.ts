import type { Area } from '../../world';
import { booking } from './booking';
import { coachingDoors } from './doors';
import { messages } from './messages';
import { onboarding } from './onboarding';
import { overview } from './overview';
import { resources } from './resources';
import { sessions } from './sessions';

/** One-to-one coaching. */
export const coaching: Area = (api, world, doors) => {
  overview(api, world, doors);
  onboarding(api, world, doors);
  sessions(api, world, doors);
  resources(api, world, doors);
  booking(api, world, doors);
  messages(api, world, doors);
  coachingDoors(api, world, doors);
};
