import type { EnterpriseInfo } from '~/api/records/account';
import { FormInput } from '~/tykit/form/FormInput';
import { BusinessLicence, CompanyFields } from './CompanyFields';
import { asInviteCode } from './Field';
import type { RegisterLimits } from './limits';
import { SampleLicence } from './SampleLicence';

/** The limits are left out where an earlier step has asked for the invite code: then the form has no field for it. */
interface CompanyFormProps extends Partial<RegisterLimits> {
  info: EnterpriseInfo;
  /** While the information is under review it can only be read. */
  disabled?: boolean;
  onChange: (change: EnterpriseInfo) => void;
}

/** The form for all information about an enterprise. */
export function CompanyForm({ info, disabled, openFlag, registerLimitType, onChange }: CompanyFormProps) {
  const setLicence = (businessLicenseUrl: string) => onChange({ businessLicenseUrl });
  return (
    <>
      <CompanyFields info={info} disabled={disabled} onChange={onChange} />
      <BusinessLicence
        images={info.businessLicenseUrl ? [info.businessLicenseUrl] : []}
        disabled={disabled}
        onAdd={setLicence}
        onRemove={() => setLicence('')}
        help={<SampleLicence />}
      />
      {openFlag === 1 && (
        <FormInput
          required={registerLimitType === 1}
          requiredPosition="left"
          label="邀请码"
          placeholder="请输入您获得的邀请码"
          disabled={disabled}
          defaultValue={info.inviteCode}
          onChange={(code) => onChange({ inviteCode: asInviteCode(code) })}
        />
      )}
    </>
  );
}
