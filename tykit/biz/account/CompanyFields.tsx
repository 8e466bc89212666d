import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { EnterpriseInfo } from '~/api/records/account';
import { FormInput } from '~/tykit/form/FormInput';
import { rowStyles, Star } from '~/tykit/form/FormRow';
import { FormSelect } from '~/tykit/form/FormSelect';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';
import { Upload } from '~/tykit/upload/Upload';
import { UploadedPicture } from '~/tykit/upload/UploadedPicture';
import { PhysiquePicker } from './enterprise';
import { findBusinessNatureName } from './natures';

interface CompanyFieldsProps {
  info: EnterpriseInfo;
  /** While the information is under review it can only be read. */
  disabled?: boolean;
  onChange: (change: EnterpriseInfo) => void;
}

/** The nature, name and credit code of a company. */
export function CompanyFields({ info, disabled, onChange }: CompanyFieldsProps) {
  const nature = info.businessNatureType;
  return (
    <>
      <PhysiquePicker
        title="请选择"
        disabled={disabled}
        value={nature ? [nature] : undefined}
        onChange={([value]) => onChange({ businessNatureType: Number(value) })}
      >
        <FormSelect
          request
          label="公司性质"
          placeholder="请选择"
          disabled={disabled}
          selected={{ value: findBusinessNatureName(nature) }}
        />
      </PhysiquePicker>
      <FormInput
        required
        requiredPosition="left"
        label="公司名称"
        placeholder="请按营业执照填写"
        disabled={disabled}
        defaultValue={info.enterpriseName}
        onChange={(enterpriseName) => onChange({ enterpriseName })}
      />
      <FormInput
        required
        requiredPosition="left"
        label="统一社会信用代码"
        placeholder="即纳税人识别号（税号）"
        maxLength={60}
        disabled={disabled}
        defaultValue={info.socialCreditCode}
        onChange={(socialCreditCode) => onChange({ socialCreditCode })}
      />
    </>
  );
}

interface BusinessLicenceProps {
  /** At most one. */
  images: readonly string[];
  disabled?: boolean;
  onAdd: (address: string) => void;
  onRemove: (position: number) => void;
  /** Shown before the note about the accepted pictures. */
  help?: ReactNode;
}

/** The picture of a company's business licence. */
export function BusinessLicence({ images, disabled, onAdd, onRemove, help }: BusinessLicenceProps) {
  return (
    <View style={[rowStyles.row, styles.licence]}>
      <View style={{ flexDirection: 'row' }}>
        <Star />
        <Text>上传营业执照</Text>
      </View>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.strip}>
        {images.map((address, at) => (
          <UploadedPicture
            key={address}
            src={address}
            resizeMode="contain"
            style={styles.picture}
            removeLabel="删除图片"
            onRemove={disabled ? undefined : () => onRemove(at)}
          />
        ))}
        {!images.length && !disabled && (
          <Upload onChange={(address) => address && onAdd(address)} labelStyle={styles.picture} />
        )}
      </ScrollView>
      <View style={{ flexDirection: 'row', alignItems: 'center' }}>
        {help}
        <Text style={styles.note}>仅支持jpg、jpeg、png、gif文件，最多上传1张，大小不超过5M</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  licence: { flexDirection: 'column', alignItems: 'flex-start', gap: look.gap, paddingVertical: look.edge },
  strip: { gap: look.gap, paddingTop: look.gap, paddingRight: look.gap },
  picture: { width: 72, height: 72, borderRadius: look.radius, backgroundColor: look.muted },
  note: { flex: 1, fontSize: 12, color: look.soft },
});
