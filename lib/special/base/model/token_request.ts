/** A customer's sign-in by phone number. The signature covers the user name and the uid. */
export interface TokenRequest {
  uid: string;
  username: string;
  signature: string;
  countryCode: string | undefined;
  deviceId: string;
  deviceName: string;
}
