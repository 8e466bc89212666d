import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { theme } from '~/core/theme';
import { platforms } from '~/tykit/biz/wishes/states';
import { Chip } from '~/tykit/buttons/Chip';
import { FormInput } from '~/tykit/form/FormInput';
import { Star } from '~/tykit/form/FormRow';
import { FormScroll } from '~/tykit/form/FormScroll';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text, TextInput } from '~/tykit/Text';
import { PictureStrip } from '~/tykit/upload/PictureStrip';
import { Upload } from '~/tykit/upload/Upload';
import type { Typed } from '../rules';

interface WishAddFormProps {
  typed: Typed;
  changeInfo: (change: Partial<Typed>) => void;
  /** Gets the address of the uploaded picture, or an empty text after a failure. */
  addPicture: (address: string) => void;
  openPictures: (pictures: readonly string[]) => void;
  openHelp: () => void;
}

const MOST_PICTURES = 9;

export function WishAddForm({ typed, changeInfo, addPicture, openPictures, openHelp }: WishAddFormProps) {
  const { albums, platformType } = typed;
  const text = (key: Exclude<keyof Typed, 'albums' | 'platformType'>) => ({
    defaultValue: typed[key],
    onChange: (value: string) => changeInfo({ [key]: value }),
  });
  return (
    <FormScroll contentContainerStyle={styles.form}>
      <View style={styles.card}>
        <FormInput
          label="商品名称"
          required
          requiredPosition="left"
          placeholder="请输入"
          maxLength={100}
          {...text('wishGoodsName')}
        />
        <Block label="所在平台" isRequired>
          <View style={styles.chips}>
            {platforms.map((name, value) => (
              <Chip
                key={name}
                text={name}
                isChosen={platformType === value}
                onPress={() => changeInfo({ platformType: value })}
              />
            ))}
          </View>
        </Block>
        <Block
          label="商品链接"
          isRequired
          right={
            <Tap label="如何获取商品链接" reach={8} onPress={openHelp} style={styles.help}>
              <Icon name="help" size={14} color={theme.getThemeColor()} />
              <Text style={{ fontSize: 12, color: theme.getThemeColor() }}>如何获取</Text>
            </Tap>
          }
        >
          <Lines
            label="商品链接"
            placeholder="请粘贴以 https:// 开头的商品链接"
            maxLength={1_000}
            {...text('wishGoodsUrl')}
          />
        </Block>
      </View>
      <View style={styles.card}>
        <FormInput
          label="预期价格"
          placeholder="选填，单位：元"
          keyboardType="decimal-pad"
          maxLength={10}
          {...text('expectPrice')}
        />
        <FormInput label="商品品牌" placeholder="选填" maxLength={50} {...text('wishGoodsBrand')} />
        <Block label="商品图片">
          <View style={{ marginHorizontal: -look.edge }}>
            <PictureStrip
              pictures={albums}
              label="图片"
              onRemove={(index) => changeInfo({ albums: albums.filter((_, at) => at !== index) })}
              onOpen={(index) => openPictures([...albums.slice(index), ...albums.slice(0, index)])}
            >
              {albums.length < MOST_PICTURES && <Upload onChange={addPicture} labelStyle={styles.tile} />}
            </PictureStrip>
          </View>
        </Block>
        <Block label="商品描述">
          <Lines label="商品描述" placeholder="选填，例如颜色、型号" maxLength={500} {...text('wishGoodsDetail')} />
        </Block>
      </View>
    </FormScroll>
  );
}

interface BlockProps {
  label: string;
  isRequired?: boolean;
  right?: ReactNode;
  children: ReactNode;
}

/** A label with its content below. */
const Block = ({ label, isRequired, right, children }: BlockProps) => (
  <View style={styles.block}>
    <View style={styles.label}>
      <Text style={{ flex: 1 }}>
        {isRequired && <Star />}
        {label}
      </Text>
      {right}
    </View>
    {children}
  </View>
);

interface LinesProps {
  label: string;
  placeholder: string;
  maxLength: number;
  defaultValue: string;
  onChange: (text: string) => void;
}

/** A text field that grows with its text. */
function Lines({ label, defaultValue, onChange, ...typing }: LinesProps) {
  return (
    <TextInput
      multiline
      accessibilityLabel={label}
      value={defaultValue}
      onChangeText={onChange}
      style={styles.lines}
      {...typing}
    />
  );
}

const styles = StyleSheet.create({
  form: { padding: look.edge, gap: look.gap },
  card: { borderRadius: look.radius, overflow: 'hidden', backgroundColor: look.card },
  block: { padding: look.edge, gap: look.gap },
  label: { flexDirection: 'row', alignItems: 'center' },
  help: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  chips: { flexDirection: 'row', gap: look.gap },
  tile: { width: 56, height: 56 },
  lines: {
    minHeight: 64,
    padding: look.gap,
    borderRadius: 6,
    textAlignVertical: 'top',
    backgroundColor: look.ground,
  },
});
