import { MessageDialog } from '../../base/dialog/message_dialog.tsx';
import { BaseTrans } from '../../base/package/base_trans.ts';
import { onVerificationFailed } from '../phone_authentic/phone_handle_mix.ts';
import { CodeProvider } from '../phone_otp_verify/code_provider.ts';

const seconds = 30;

/** Checks the code that Firebase has sent. A new one may be had at any time. */
export class PhoneFirebaseVerifyProvider extends CodeProvider {
  override onInit() {
    this.expectCode(seconds);
  }

  reSendSmsCode = () =>
    this.once(async () => {
      if (!this.view.props.phone) return MessageDialog.show(this.view, BaseTrans.$plsValidPhone);
      return this.loading(async () => {
        const { error } = await this.sendByFirebase();
        if (error) return onVerificationFailed(this.view, error);
        this.clearCode();
        this.expectCode(seconds);
        return this.leadTo(this.codeField.current);
      });
    });

  protected verifyCode(code: string) {
    return this.confirmByFirebase(code);
  }
}
