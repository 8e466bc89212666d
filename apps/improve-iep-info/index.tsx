import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { LoginRecord } from '~/api/records/account';
import { msg, tip } from '~/core/msg';
import { succeeded } from '~/core/request/answer';
import type { ScreenProps } from '~/core/routes';
import { theme } from '~/core/theme';
import { inTime } from '~/core/util/inTime';
import { CompanyForm } from '~/tykit/biz/account/CompanyForm';
import { APPROVED, companyIn, UNDER_REVIEW, withTyped } from '~/tykit/biz/account/company';
import { hasTokenOf, leaveUnproved } from '~/tykit/biz/account/incomplete';
import { fetchLimits, type RegisterLimits } from '~/tykit/biz/account/limits';
import { ReviewNotice } from '~/tykit/biz/account/ReviewNotice';
import { showRegisterModel } from '~/tykit/biz/account/showRegisterModel';
import { keepLogin } from '~/tykit/biz/account/steps';
import { submitEnterprise } from '~/tykit/biz/account/submitEnterprise';
import { openUserCentre } from '~/tykit/biz/account/userCentre';
import { mergePurchase } from '~/tykit/biz/cart/mergePurchase';
import { LongButton } from '~/tykit/buttons/LongButton';
import { FormScroll } from '~/tykit/form/FormScroll';
import { Rows } from '~/tykit/form/Rows';
import { look } from '~/tykit/look';
import { LoadedPage } from '~/tykit/page/LoadedPage';
import { Text } from '~/tykit/Text';

/** Enters the mall after the company's login. */
function enter({ couponResponse }: LoginRecord): void {
  void mergePurchase();
  void showRegisterModel(couponResponse, true);
  // Closes the login page below, too.
  msg.emit('router: backToTop');
  openUserCentre();
}

/** Shows an enterprise the state of its review, and lets it correct refused information. */
export default function ImproveIepInfo({ route: { params } }: ScreenProps<'ImproveIepInfo'>) {
  const customerId = params?.customerId ?? '';
  // The answer contains a login, so a customer id is not enough: the device must have the account's own token.
  const [isOwn] = useState(() => hasTokenOf(customerId));
  useEffect(() => {
    if (!isOwn) leaveUnproved();
  }, [isOwn]);
  // Until the mall has answered, the invite code is optional.
  const [limits, setLimits] = useState<RegisterLimits>({ registerLimitType: 0, openFlag: 1 });
  const load = async () => {
    const loadingLimits = fetchLimits().then((found) => found && setLimits(found));
    const answer = await ask('GET /enterprise/customer/:customerId', { customerId });
    await inTime(loadingLimits);
    // Another account may have logged in meanwhile.
    const isStillOwn = succeeded(answer) && hasTokenOf(customerId);
    if (isStillOwn && companyIn(answer.context).enterpriseCheckState === APPROVED) {
      // The review was passed after the login.
      keepLogin(answer.context);
      tip('登录成功');
      enter(answer.context);
    }
    return answer;
  };
  if (!isOwn) return null;
  return (
    <LoadedPage title="完善企业账户信息" load={load}>
      {(record) =>
        hasTokenOf(customerId) && (
          <Company key={record.enterpriseCheckState} customerId={customerId} record={record} limits={limits} />
        )
      }
    </LoadedPage>
  );
}

interface CompanyProps {
  customerId: string;
  record: LoginRecord;
  limits: RegisterLimits;
}

function Company({ customerId, record, limits }: CompanyProps) {
  const [company, setCompany] = useState(() => companyIn(record));
  const isReadOnly = company.enterpriseCheckState === UNDER_REVIEW;
  return (
    <FormScroll>
      {isReadOnly ? (
        <ReviewNotice icon="time" title="您提交的账户信息正在审核中，请耐心等待。" lines={[]} />
      ) : !company.isRefused ? (
        <ReviewNotice icon="edit" title="您还需完善账户信息" lines={['才可正常访问']} />
      ) : (
        <ReviewNotice
          icon="alert"
          title="您提交的账户信息审核未通过！"
          lines={[
            ...(company.enterpriseCheckTip ? [<Reason key="reason" text={company.enterpriseCheckTip} />] : []),
            '请您修改公司信息后重新提交',
          ]}
        />
      )}
      <Rows>
        <View style={styles.heading}>
          <Text accessibilityRole="header" style={styles.title}>
            企业用户注册
          </Text>
          <Text style={{ fontSize: 12, color: look.soft }}>填写公司信息</Text>
        </View>
        <CompanyForm
          {...limits}
          info={company.enterpriseInfoVO}
          disabled={isReadOnly}
          onChange={(change) => setCompany((now) => ({ ...now, ...withTyped(now, change) }))}
        />
      </Rows>
      {!isReadOnly && (
        <LongButton text="提交" onClick={() => submitEnterprise(customerId, company.enterpriseInfoVO, limits, enter)} />
      )}
    </FormScroll>
  );
}

const Reason = ({ text }: { text: string }) => (
  <>
    原因是:<Text style={{ color: theme.getThemeColor() }}>{text}</Text>
  </>
);

const styles = StyleSheet.create({
  heading: {
    padding: look.edge,
    gap: 4,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: look.hairline,
  },
  title: { fontSize: 16, fontWeight: '600' },
});
