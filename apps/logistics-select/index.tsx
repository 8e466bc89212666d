import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { ExpressCompanyVO } from '~/api/records/system';
import { msg, tip } from '~/core/msg';
import type { ScreenProps } from '~/core/routes';
import { session } from '~/core/session';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import type { ShipmentForm } from '~/tykit/biz/returns/shipment';
import { KitButton } from '~/tykit/buttons/KitButton';
import { FormScroll } from '~/tykit/form/FormScroll';
import { FormSelect } from '~/tykit/form/FormSelect';
import { Rows } from '~/tykit/form/Rows';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { LoadedPart } from '~/tykit/page/useLoaded';
import { TextInput } from '~/tykit/Text';

const LONGEST = 10;

/** Puts the carrier into the stored shipment form and returns to it. */
async function chooseCompany({ expressName, expressCode }: ExpressCompanyVO): Promise<void> {
  const form = await storage.getJson<ShipmentForm>(cache.LOGISTICS_INFO);
  if (!form) return;
  await storage.setJson(cache.LOGISTICS_INFO, { ...form, expressName, expressCode });
  msg.emit('router: back');
}

/** A list of carriers, and a field for the name of another one. */
export default function LogisticsSelect({ route }: ScreenProps<'LogisticsSelect'>) {
  const [typed, setTyped] = useState('');
  const save = () => {
    const expressName = typed.trim();
    if (!expressName) return tip('请填写物流公司名称');
    if (expressName.length > LONGEST) return tip('物流公司名称不能超过10个字符');
    return chooseCompany({ expressName, expressCode: '' });
  };
  // The mall's own platform has a separate list of carriers.
  const load = () =>
    route.params.sellPlatformType === 0
      ? ask('POST /boss/expressCompany/bySell', { body: { sellPlatformType: 0 } })
      : ask('GET /boss/expressCompany');
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="物流公司选择" />
      <Rows>
        <View style={styles.entry}>
          <TextInput
            accessibilityLabel="物流公司名称"
            autoFocus={session.keyBoardShow}
            placeholder="没有选择物流公司请在此输入"
            value={typed}
            onChangeText={setTyped}
            style={styles.input}
          />
          <KitButton size="middle" type="primaryLine" onPress={() => save()}>
            保存
          </KitButton>
        </View>
      </Rows>
      <LoadedPart load={load}>
        {(companies) => (
          <FormScroll>
            <Rows>
              {companies.map((company, at) => (
                <FormSelect
                  key={at}
                  label={company.expressName}
                  iconVisible={false}
                  onPress={() => void chooseCompany(company)}
                />
              ))}
            </Rows>
          </FormScroll>
        )}
      </LoadedPart>
    </View>
  );
}

const styles = StyleSheet.create({
  entry: {
    minHeight: 52,
    paddingHorizontal: look.edge,
    flexDirection: 'row',
    alignItems: 'center',
    gap: look.gap,
  },
  input: { flex: 1, height: 44 },
});
