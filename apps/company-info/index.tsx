import { StyleSheet } from 'react-native';
import { ask } from '~/api/ask';
import type { EnterpriseInfo } from '~/api/records/account';
import { tip } from '~/core/msg';
import { succeeded, tipFailure } from '~/core/request/answer';
import { BusinessEmployeeNumPicker, BusinessIndustryPicker } from '~/tykit/biz/account/enterprise';
import { findBusinessIndustryName } from '~/tykit/biz/account/industries';
import { findBusinessNatureName } from '~/tykit/biz/account/natures';
import { SubmitBar } from '~/tykit/buttons/SubmitBar';
import { drafts } from '~/tykit/form/drafts';
import { FormItem } from '~/tykit/form/FormItem';
import { FormSelect } from '~/tykit/form/FormSelect';
import { Rows } from '~/tykit/form/Rows';
import { useDraft } from '~/tykit/form/useDraft';
import { look } from '~/tykit/look';
import { LoadedPage } from '~/tykit/page/LoadedPage';
import { findBusinessEmployeeNumValue } from './employees';

const load = () => ask('GET /enterpriseInfo');

/** The company data of an enterprise customer. */
export default function CompanyInfo() {
  return (
    <LoadedPage title="公司信息" load={load}>
      {({ enterpriseInfoVO = {} }) => <CompanyForm company={enterpriseInfoVO} />}
    </LoadedPage>
  );
}

const DRAFT = 'company info';
const label = { fontSize: 14 };

function CompanyForm({ company }: { company: EnterpriseInfo }) {
  const [form, change] = useDraft(DRAFT, company);
  const { businessNatureType, enterpriseName, businessEmployeeNum, businessIndustryType } = form;
  /** Sends the whole record back, including the fields that this screen doesn't show. */
  const save = async () => {
    const answer = await ask('PUT /enterpriseInfo', { body: form });
    if (!succeeded(answer)) return tipFailure(answer);
    drafts.drop(DRAFT);
    tip('保存成功');
  };
  return (
    <>
      <Rows>
        <FormItem
          labelName="公司性质"
          placeholder={findBusinessNatureName(businessNatureType) ?? ''}
          labelStyle={label}
          textStyle={styles.fixed}
        />
        <FormItem labelName="公司名称" placeholder={enterpriseName ?? ''} labelStyle={label} textStyle={styles.fixed} />
        <BusinessEmployeeNumPicker
          value={businessEmployeeNum ? [businessEmployeeNum] : undefined}
          onChange={([value]) => change({ businessEmployeeNum: Number(value) })}
        >
          <FormSelect
            label="企业人数"
            placeholder="请选择"
            selected={{ value: findBusinessEmployeeNumValue(businessEmployeeNum) }}
          />
        </BusinessEmployeeNumPicker>
        <BusinessIndustryPicker
          value={businessIndustryType ? [businessIndustryType] : undefined}
          onChange={([value]) => change({ businessIndustryType: Number(value) })}
        >
          <FormSelect
            label="企业行业"
            placeholder="请选择"
            selected={{ value: findBusinessIndustryName(businessIndustryType) }}
            numberOfLines={2}
            itemStyle={{ paddingVertical: 8 }}
          />
        </BusinessIndustryPicker>
      </Rows>
      <SubmitBar text="保存" onClick={save} />
    </>
  );
}

const styles = StyleSheet.create({
  fixed: { fontSize: 14, fontWeight: '400', color: look.soft },
});
