import { BaseTrans } from '../../base/package/base_trans.ts';
import { FormRow } from './form_row.tsx';
import type { StaffForm } from './staff_form.ts';

export const StaffFields = ({ form }: { form: StaffForm }) => (
  <>
    <FormRow of={form.fullNameController} label={BaseTrans.$fullname} autoCapitalize="words" />
    <FormRow of={form.emailController} label="Email" type="email" inputMode="email" />
  </>
);
