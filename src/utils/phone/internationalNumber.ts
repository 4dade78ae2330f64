import { typeNumber } from './phoneLibrary';

/** A number in international form as people write it: "+90 501 234 56 78". */
export const formatInternational = (number: string): string => typeNumber(number).shown;
