import { useNotifier } from '#core/base/consumer.tsx';
import { useProvider } from '#core/base/use_provider.ts';
import { BaseTrans } from '../../base/package/base_trans.ts';
import { CodePage, CodeTitle, TimeLine } from '../phone_otp_verify/code_page.tsx';
import type { PhoneVerifyProps } from '../phone_otp_verify/code_provider.ts';
import { PhoneFirebaseVerifyProvider } from './phone_firebase_verify_provider.ts';

/** Asks for the code of a brand that leaves phone numbers to Firebase. */
export function PhoneFirebaseVerifyPage(props: PhoneVerifyProps) {
  const provider = useProvider((view) => new PhoneFirebaseVerifyProvider(view), props);
  return <CodePage provider={provider} header={<Header provider={provider} />} />;
}

function Header({ provider }: { provider: PhoneFirebaseVerifyProvider }) {
  const seconds = useNotifier(provider.countDown);
  return (
    <>
      <CodeTitle text={BaseTrans.$inputVerification} />
      <TimeLine text={BaseTrans.$verificationTimeDown} time={`0:${String(seconds).padStart(2, '0')}`} />
    </>
  );
}
