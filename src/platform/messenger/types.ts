export interface MessengerUser {
  userId?: string;
  email?: string;
  name?: string;
  phone?: string;
  languageOverride?: string;
  customAttributes?: Record<string, string | number>;
}

/** The support messenger. Every operation may reject. */
export interface Messenger {
  present(): Promise<unknown>;
  presentConversation(conversationId: string): Promise<unknown>;
  logIn(user: MessengerUser): Promise<unknown>;
  updateUser(user: MessengerUser): Promise<unknown>;
  logOut(): Promise<unknown>;
  isUserLoggedIn(): Promise<boolean>;
  fetchHelpCenterCollections(): Promise<unknown>;
  getUnreadConversationCount(): Promise<number>;
  sendPushToken(token: string): Promise<unknown>;
  /** Calls back with the native event, which carries `count`; null when events can't be heard. */
  onUnreadCountChange(listener: (payload: unknown) => void): (() => void) | null;
}

/** The messenger, or null when this build has no SDK or no keys for it. */
export type LoadMessenger = () => Messenger | null;
