import { FirebaseAuthentication } from '@capacitor-firebase/authentication';
import { textClaims } from './id_token.ts';
import { type SignInAnswer, signInAt } from './social_sign_in.ts';

interface GoogleAccount {
  id: string;
  name: string;
  email: string;
  idToken: string;
}

export const googleSignIn = {
  signIn(): Promise<SignInAnswer<GoogleAccount>> {
    return signInAt(
      'google',
      () =>
        FirebaseAuthentication.signInWithGoogle({
          skipNativeAuth: true,
          customParameters: [{ key: 'prompt', value: 'select_account' }],
        }),
      ({ idToken = '' }) => {
        const claim = textClaims(idToken);
        const id = claim('sub');
        return id ? { id, name: claim('name'), email: claim('email'), idToken } : undefined;
      },
    );
  },
};
