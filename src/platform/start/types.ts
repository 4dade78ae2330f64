/** What a browser has to know of the app's addresses. A phone's links are judged when they come. */
export interface Addresses {
  /** Where the steps of something begin that can't be taken up in the middle. */
  flows: string[];
  /** Gives the address to begin at for one that the page was loaded with. */
  entryAddress: (address: string) => string;
}
