import { useState } from 'react';
import { View } from 'react-native';
import { msg } from '~/core/msg';
import { FormInput } from '~/tykit/form/FormInput';
import { Rows } from '~/tykit/form/Rows';
import { validator } from '~/tykit/form/validator';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { HeaderKey } from '~/tykit/page/HeaderKey';
import { Text } from '~/tykit/Text';
import { handBackField, type ProfileField } from './profileField';

interface ProfileTextProps {
  field: ProfileField;
  label: string;
  /** The present text. */
  value?: string;
  /** The least and the greatest number of characters. */
  limits: readonly [number, number];
  /** The field accepts no more characters than the limit. */
  isCut?: boolean;
}

/** A screen on which the user edits one text of his profile. */
export function ProfileText({ field, label, value = '', limits, isCut }: ProfileTextProps) {
  const [text, setText] = useState(value);
  const [minLength, maxLength] = limits;
  const save = async () => {
    if (!validator(text, label, { required: true, minLength, maxLength })) return;
    await handBackField(field, text);
    msg.emit('router: back');
  };
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="基础信息" renderRight={() => <HeaderKey text="保存" onPress={save} />} />
      <Rows>
        <FormInput
          placeholder={`请输入${label}`}
          multiline={!isCut}
          maxLength={isCut ? maxLength : undefined}
          defaultValue={text}
          onChange={setText}
          leftStyle={{ display: 'none' }}
          rightStyle={{ marginLeft: 0 }}
        />
      </Rows>
      <Text style={{ padding: look.edge, fontSize: 12, color: look.soft }}>
        {`${minLength}～${maxLength}个字符，可由中英文、数字等符号组成`}
      </Text>
    </View>
  );
}
