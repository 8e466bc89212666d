import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';

export const Heading = ({ text }: { text: string }) => (
  <Text style={{ padding: look.edge, paddingBottom: 4, fontWeight: '500' }}>{text}</Text>
);
