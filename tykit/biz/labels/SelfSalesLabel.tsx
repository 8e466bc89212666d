import { KitLabel } from '~/tykit/labels/KitLabel';
import type { LabelType } from '~/uilib/components/label/LabelDesign';

/** Marks the platform's own goods and stores. */
export const SelfSalesLabel = ({ text = '自营', type = 'gold' }: { text?: string; type?: LabelType }) => (
  <KitLabel name={text} type={type} />
);
