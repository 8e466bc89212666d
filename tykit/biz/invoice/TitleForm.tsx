import { useState } from 'react';
import { StyleSheet } from 'react-native';
import type { CustomerInvoiceVO } from '~/api/records/customers';
import { FormInput } from '~/tykit/form/FormInput';
import { inFours, typedInFours } from '~/tykit/form/inFours';
import { Rows } from '~/tykit/form/Rows';
import { COMPANY, VAT } from './titles';
import { VatPicture } from './VatPicture';

interface TitleFormProps {
  title: CustomerInvoiceVO;
  onChange: (change: CustomerInvoiceVO) => void;
}

const MOST_OF_NAME = 50;
const MOST_OF_TAX_NUMBER = 20;

/** The form of an invoice title. Its fields depend on the kind. */
export function TitleForm({ title, onChange }: TitleFormProps) {
  if (title.invoiceStyle === VAT) return <VatForm title={title} onChange={onChange} />;
  return (
    <Rows>
      <FormInput
        label="发票抬头"
        leftStyle={styles.label}
        placeholder="请输入发票抬头"
        maxLength={MOST_OF_NAME}
        defaultValue={title.companyName}
        onChange={(companyName) => onChange({ companyName })}
      />
      {title.invoiceStyle === COMPANY && (
        <FormInput
          label="纳税人识别号"
          leftStyle={styles.label}
          placeholder={title.customerInvoiceId ? '请输入纳税人识别号' : '请输入正确的纳税人识别号'}
          maxLength={MOST_OF_TAX_NUMBER}
          defaultValue={title.taxpayerNumber}
          onChange={(taxpayerNumber) => onChange({ taxpayerNumber })}
        />
      )}
    </Rows>
  );
}

const texts = [
  ['companyName', '单位全称', '请按营业执照填写', MOST_OF_NAME],
  ['taxpayerNumber', '纳税人识别号', '请输入纳税人识别号', MOST_OF_TAX_NUMBER],
  ['companyPhone', '注册电话', '请输入注册电话', 20],
  ['companyAddress', '注册地址', '请输入注册地址', 60],
] as const;

function VatForm({ title, onChange }: TitleFormProps) {
  const [bankNo, setBankNo] = useState(inFours(title.bankNo));
  const typeBankNo = (typed: string) => {
    setBankNo(typedInFours(bankNo, typed));
    onChange({ bankNo: typed.replace(/\s/g, '') });
  };
  return (
    <>
      <Rows>
        {texts.map(([field, label, placeholder, maxLength]) => (
          <FormInput
            key={field}
            label={label}
            placeholder={placeholder}
            maxLength={maxLength}
            defaultValue={title[field]}
            onChange={(text) => onChange({ [field]: text })}
            {...atRight}
          />
        ))}
        <FormInput
          label="银行基本户号"
          placeholder="请输入银行基本户号"
          keyboardType="number-pad"
          maxLength={37}
          defaultValue={bankNo}
          onChange={typeBankNo}
          {...atRight}
        />
        <FormInput
          label="开户行"
          placeholder="请输入开户行"
          maxLength={MOST_OF_NAME}
          defaultValue={title.bankName}
          onChange={(bankName) => onChange({ bankName })}
          {...atRight}
        />
      </Rows>
      <Rows>
        <VatPicture
          label="营业执照"
          src={title.businessLicenseImg}
          onChange={(businessLicenseImg) => onChange({ businessLicenseImg })}
        />
        <VatPicture
          label="一般纳税人资格证明"
          src={title.taxpayerIdentificationImg}
          onChange={(taxpayerIdentificationImg) => onChange({ taxpayerIdentificationImg })}
        />
      </Rows>
    </>
  );
}

const styles = StyleSheet.create({
  label: { minWidth: 88 },
  row: { minHeight: 50 },
  right: { textAlign: 'right' },
});
const atRight = { itemStyle: styles.row, rightTextInputStyle: styles.right };
