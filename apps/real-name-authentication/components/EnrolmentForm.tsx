import { useState } from 'react';
import { ask } from '~/api/ask';
import type { LedgerAccountVO, LedgerEnrolment } from '~/api/records/bankAccounts';
import { submitOnce } from '~/api/submitOnce';
import { tip } from '~/core/msg';
import { AgreementRow } from '~/tykit/biz/account/AgreementRow';
import { BottomBar } from '~/tykit/buttons/BottomBar';
import { ButtonPair } from '~/tykit/buttons/ButtonPair';
import { SubmitBar } from '~/tykit/buttons/SubmitBar';
import { drafts } from '~/tykit/form/drafts';
import { FormInput } from '~/tykit/form/FormInput';
import { FormScroll } from '~/tykit/form/FormScroll';
import { Rows } from '~/tykit/form/Rows';
import { useDraft } from '~/tykit/form/useDraft';
import { bankFault, enrolmentIn, openAgreement, type Paper, personFault, picturesIn, UNDER_AUDIT } from '../enrolment';
import { Heading } from './Heading';
import { Papers } from './PaperPicture';
import { PaperUpload } from './PaperUpload';
import { RealNameAuthenticationSteps } from './RealNameAuthenticationSteps';

/** The draft contains photos of identity papers. Drafts are only held in memory. */
const DRAFT = 'enrolment';

type TextField = 'larName' | 'larIdCard' | 'merContactMobile' | 'openningBankName' | 'acctNo';

interface EnrolmentFormProps {
  /** The refused enrolment; empty for a first one. */
  account: LedgerAccountVO;
  onSaved: () => void;
}

/** The enrolment in two steps: the customer's identity, then his bank account. */
export function EnrolmentForm({ account, onSaved }: EnrolmentFormProps) {
  const [step, setStep] = useState<1 | 2>(1);
  const [{ form, pictures }, keep] = useDraft(DRAFT, { form: enrolmentIn(account), pictures: picturesIn(account) });
  /** The agreement has to be accepted again each time. */
  const [acceptFlag, setAccepted] = useState(false);
  const change = (some: LedgerEnrolment) => keep((now) => ({ form: { ...now.form, ...some } }));
  const field = (name: TextField) => ({
    required: true,
    requiredPosition: 'left' as const,
    leftStyle: { minWidth: 88 },
    defaultValue: form[name],
    onChange: (text: string) => change({ [name]: text.trim() }),
  });
  /** Keeps the reference for the server together with the picture on show, so that they always match. */
  const paper = (name: Paper) => ({
    name,
    src: pictures[name],
    onChange: (reference: string, src: string) => {
      change({ [name]: reference });
      keep((now) => ({ pictures: { ...now.pictures, [name]: src } }));
    },
  });

  const next = () => {
    const fault = personFault(form);
    if (fault) return tip(fault);
    setStep(2);
  };
  const submit = async () => {
    const fault = bankFault({ ...form, acceptFlag });
    if (fault) return tip(fault);
    await submitOnce({
      what: ['split-account enrolment'],
      send: () => ask('POST /ledgeraccount/save', { body: { ...form, acceptFlag: true } }),
      lookUp: () => ask('GET /ledgeraccount'),
      find: ({ ledgerAccountVO }) => ledgerAccountVO?.accountState === UNDER_AUDIT,
      place: '实名认证',
      done: () => {
        drafts.drop(DRAFT);
        tip('提交成功！');
        onSaved();
      },
    });
  };
  return (
    <>
      <FormScroll>
        <RealNameAuthenticationSteps current={step} />
        {step === 1 ? (
          <>
            <Heading text="请上传身份证的正反面" />
            <Papers>
              <PaperUpload {...paper('idCardFrontPic')} label="点击上传身份证人像面图片" />
              <PaperUpload {...paper('idCardBackPic')} label="点击上传身份证国徽面图片" />
            </Papers>
            <Heading text="请完善您的个人信息" />
            <Rows>
              <FormInput label="姓名" placeholder="请输入姓名" maxLength={20} {...field('larName')} />
              <FormInput label="身份证号" placeholder="请输入身份证号" maxLength={18} {...field('larIdCard')} />
              <FormInput
                label="联系电话"
                placeholder="请输入联系电话"
                type="tel"
                maxLength={11}
                {...field('merContactMobile')}
              />
            </Rows>
          </>
        ) : (
          <>
            <Heading text="请上传银行卡的正面" />
            <Papers>
              <PaperUpload {...paper('bankCardPic')} label="点击上传银行卡正面图片" />
            </Papers>
            <Heading text="请完善您的银行卡信息" />
            <Rows>
              <FormInput
                label="开户行名称"
                placeholder="请输入开户行名称"
                maxLength={40}
                {...field('openningBankName')}
              />
              <FormInput
                label="银行卡号"
                placeholder="请输入银行卡号"
                type="number"
                maxLength={32}
                {...field('acctNo')}
              />
            </Rows>
          </>
        )}
      </FormScroll>
      {step === 1 ? (
        <SubmitBar text="下一步" onClick={next} />
      ) : (
        <BottomBar>
          <AgreementRow
            checked={acceptFlag}
            onCheck={() => setAccepted(!acceptFlag)}
            agreements={[{ name: '《分账合作协议》', onPress: openAgreement }]}
          />
          <ButtonPair other={{ text: '上一步', onPress: () => setStep(1) }} main={{ text: '提交', onPress: submit }} />
        </BottomBar>
      )}
    </>
  );
}
