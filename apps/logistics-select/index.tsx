import { Component } from 'react';
import { StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { ExpressCompanyVO } from '~/api/records/system';
import { msg, tip } from '~/core/msg';
import { succeeded } from '~/core/request/answer';
import { CacheDecorator } from '~/core/request/cacheDecorator';
import type { ScreenProps } from '~/core/routes';
import { session } from '~/core/session';
import { Actor, Relax, Store, StoreProvider } from '~/core/state/store';
import { keptShipment } from '~/tykit/biz/returns/shipment';
import { KitButton } from '~/tykit/buttons/KitButton';
import { FormScroll } from '~/tykit/form/FormScroll';
import { FormSelect } from '~/tykit/form/FormSelect';
import { Rows } from '~/tykit/form/Rows';
import { LoadFailed } from '~/tykit/list/LoadFailed';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { Loading } from '~/tykit/page/Loading';
import { TextInput } from '~/tykit/Text';

type State = {
  /** Absent until they have come. */
  logisticsList?: readonly ExpressCompanyVO[];
  isFailed: boolean;
  name: string;
};

class LogisticsListActor extends Actor<State> {
  defaultState(): State {
    return { logisticsList: undefined, isFailed: false, name: '' };
  }
}

const LONGEST = 10;

class LogisticsSelectStore extends Store<State> {
  override bindActor() {
    return [new LogisticsListActor()];
  }

  /** The mall's own platform ships with carriers of its own. */
  init = async (sellPlatformType?: number | null): Promise<void> => {
    const isOwn = sellPlatformType === 0;
    const answer = await (isOwn
      ? ask('POST /boss/expressCompany/bySell', { body: { sellPlatformType: 0 } })
      : ask('GET /boss/expressCompany'));
    this.set({ isFailed: !succeeded(answer), logisticsList: succeeded(answer) ? answer.context : undefined });
  };

  save = async (): Promise<void> => {
    const expressName = this.state().get('name').trim();
    if (!expressName) return tip('请填写物流公司名称');
    if (expressName.length > LONGEST) return tip('物流公司名称不能超过10个字符');
    await this.chooseCompany({ expressName, expressCode: '' });
  };

  /** Puts the carrier into the form that waits for it, and goes back there. */
  chooseCompany = async ({ expressName, expressCode }: ExpressCompanyVO): Promise<void> => {
    const form = await keptShipment.read();
    if (!form) return;
    await keptShipment.keep({ ...form, expressName, expressCode });
    msg.emit('router: refreshRoute', { routeName: 'LogisticsInput', isAnew: true });
    msg.emit('router: back');
  };
}

/** Carriers, and a field for one that is not among them. */
class LogisticsSelect extends Component<ScreenProps<'LogisticsSelect'>> {
  store!: LogisticsSelectStore;

  #load = () => this.store.init(this.props.route.params.sellPlatformType);
  override componentDidMount() {
    return this.#load();
  }

  override render() {
    return (
      <View style={{ flex: 1, backgroundColor: look.ground }}>
        <Header title="物流公司选择" />
        <NameEntry />
        <Companies onRetry={() => void this.#load()} />
      </View>
    );
  }
}

const NameEntry = Relax<LogisticsSelectStore>()(['name', 'set', 'save'], ({ relaxProps: { name, set, save } }) => (
  <Rows>
    <View style={styles.entry}>
      <TextInput
        accessibilityLabel="物流公司名称"
        autoFocus={session.keyBoardShow}
        placeholder="没有选择物流公司请在此输入"
        placeholderTextColor={look.soft}
        value={name}
        onChangeText={(text) => set({ name: text })}
        style={styles.input}
      />
      <KitButton size="middle" type="primaryLine" onPress={() => void save()}>
        保存
      </KitButton>
    </View>
  </Rows>
));

const Companies = Relax<LogisticsSelectStore, { onRetry: () => void }>()(
  ['logisticsList', 'isFailed', 'chooseCompany'],
  ({ onRetry, relaxProps: { logisticsList, isFailed, chooseCompany } }) => {
    if (isFailed) return <LoadFailed onRetry={onRetry} />;
    if (!logisticsList) return <Loading />;
    return (
      <FormScroll>
        <Rows>
          {logisticsList.map((company, at) => (
            <FormSelect
              key={at}
              label={company.expressName}
              iconVisible={false}
              onPress={() => void chooseCompany(company)}
            />
          ))}
        </Rows>
      </FormScroll>
    );
  },
);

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

export default CacheDecorator()(StoreProvider(LogisticsSelectStore)(LogisticsSelect));
