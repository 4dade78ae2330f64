export interface GoogleSignInAnswer {
  /** "success" and "cancelled" are the known ones. */
  type?: string;
  idToken?: string | null;
}

export type GoogleFailure = 'cancelled' | 'inProgress' | 'playServicesUnavailable';

export interface GoogleClientIds {
  ios?: string;
  web?: string;
}

/** The Google accounts of the device. Everything asynchronous may reject, or never settle. */
export interface GoogleAccounts {
  configure(clientIds: GoogleClientIds): void;
  /** Rejects where Google Play services are missing. */
  checkPlayServices(): Promise<unknown>;
  /** Lets the student choose an account. */
  signIn(): Promise<GoogleSignInAnswer>;
  signOut(): Promise<unknown>;
  /** What the status code of a failure stands for; nothing for any other code. */
  failureOf(code: unknown): GoogleFailure | undefined;
}

export interface AppleIdentity {
  identityToken: string | null;
  /** Apple tells the name only at the first sign-in. */
  givenName?: string | null;
  familyName?: string | null;
}

/** A failure with the code "ERR_REQUEST_CANCELED" is the student's own doing. */
export type RequestAppleIdentity = (hashedNonce: string) => Promise<AppleIdentity>;

/** A person signed in to Firebase Authentication. */
export interface ProviderUser {
  displayName: string | null;
  getIdToken(): Promise<string>;
  setDisplayName(displayName: string): Promise<void>;
}

/** Firebase Authentication, which vouches for a provider's sign-in. */
export interface FirebaseIdentity {
  signInWithGoogle(googleIdToken: string): Promise<ProviderUser>;
  signInWithApple(identityToken: string, nonce: string): Promise<ProviderUser>;
  /** Does nothing when nobody is signed in. */
  signOut(): Promise<void>;
}

/** Without a name the app's own Firebase instance; with one a second instance beside it. */
export type OpenFirebaseIdentity = (instanceName?: string) => FirebaseIdentity;
