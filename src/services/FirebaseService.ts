/** Analytics. No plug-in for it is installed, so events end here. */
export class FirebaseService {
  logEvent(_name: string, _parameters?: unknown) {}
  setUserId(_id: string) {}
  setUserProperty(_name: string, _value: unknown) {}
}
