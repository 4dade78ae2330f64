import type { Area } from '../world';
import { analytics } from './analytics';
import { auth } from './auth';
import { calendar } from './calendar';
import { coaching } from './coaching';
import { configuration } from './configuration';
import { conversations } from './conversations';
import { devices } from './devices';
import { documents } from './documents';
import { examClub } from './examClub';
import { homework } from './homework';
import { learning } from './learning';
import { liveCourses } from './liveCourses';
import { media } from './media';
import { parents } from './parents';
import { places } from './places';
import { tasks } from './tasks';
import { texts } from './texts';
import { updates } from './updates';
import { uploads } from './uploads';
import { usage } from './usage';
import { user } from './user';
import { website } from './website';

/** A new area is a file beside this one and a line here. */
export const areas: Area[] = [
  analytics,
  auth,
  calendar,
  coaching,
  configuration,
  conversations,
  devices,
  documents,
  examClub,
  homework,
  learning,
  liveCourses,
  media,
  parents,
  places,
  tasks,
  texts,
  updates,
  uploads,
  usage,
  user,
  website,
];
