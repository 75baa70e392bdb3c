/** Which set of screens the app shows; "waiting" until the roles of a session without a chosen role are known. */
export type Branch = 'signedOut' | 'waiting' | 'roleChoice' | 'worker' | 'supervision';

interface SignInState {
  isLogin: boolean;
  /** The chosen role, "" while none is. */
  role: string;
  roles: string[];
}

export function branchOf({ isLogin, role, roles }: SignInState): Branch {
  if (!isLogin && role === '') return 'signedOut';
  if (role === 'AWW') return 'worker';
  if (role !== '') return 'supervision';
  return roles.length === 0 ? 'waiting' : 'roleChoice';
}
