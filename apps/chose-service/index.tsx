import { ScrollView, StyleSheet } from 'react-native';
import { msg } from '~/core/msg';
import type { ScreenProps } from '~/core/routes';
import { openUserCentre, userCentre } from '~/tykit/biz/account/userCentre';
import { SlowTap } from '~/tykit/buttons/SlowTap';
import { rowStyles } from '~/tykit/form/FormRow';
import { Rows } from '~/tykit/form/Rows';
import { Icon } from '~/tykit/Icon';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { LoadedPage } from '~/tykit/page/LoadedPage';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { Text } from '~/tykit/Text';
import { findServices, type Service } from './services';

/** The QQ and WeChat contacts of a store's or the mall's customer service. */
export default function ChoseService({ route }: ScreenProps<'ChoseService'>) {
  const { storeId, whereFrom } = route.params;
  const back = () => (whereFrom === userCentre() ? openUserCentre() : msg.emit('router: back'));
  return (
    <LoadedPage title="选择客服" load={() => findServices(storeId || 0)} onBack={back}>
      {(services) =>
        services.length ? (
          <ScrollView>
            <Rows>
              {services.map((service) => (
                <ServiceRow key={service.key} service={service} />
              ))}
            </Rows>
          </ScrollView>
        ) : (
          <TYEmpty emptyImg="headphones" desc="暂时没有可以联系的客服" />
        )
      }
    </LoadedPage>
  );
}

const ServiceRow = ({ service: { name, by, icon, open } }: { service: Service }) => (
  <SlowTap label={name} onPress={open} style={[rowStyles.row, styles.row]}>
    {icon ? (
      <TYImage src={icon} style={styles.icon} />
    ) : (
      <Icon name={by === 'QQ' ? 'chat' : 'service'} size={28} color={by === 'QQ' ? '#12B7F5' : '#07C160'} />
    )}
    <Text numberOfLines={1} style={{ flex: 1, fontSize: 16 }}>
      {name}
    </Text>
    <Text style={{ fontSize: 12, color: look.soft }}>{by === 'QQ' ? 'QQ' : '微信'}</Text>
    <Icon name="next" size={14} color={look.soft} />
  </SlowTap>
);

const styles = StyleSheet.create({ row: { minHeight: 60, gap: look.edge }, icon: { width: 28, height: 28 } });
