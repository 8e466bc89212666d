import { Relax } from '~/core/state/store';
import { type Option, RadioBox } from '~/tykit/check/RadioBox';
import { look } from '~/tykit/look';
import { BottomPanel } from '~/tykit/modal/BottomPanel';
import { type ReturnFormStore, returnStateList } from './store';

/** The sheets for the form's choices. */
export const Choices = Relax<ReturnFormStore>()(
  [
    'choosing',
    'returnReasonList',
    'returnWayList',
    'selectedReturnState',
    'selectedReturnReason',
    'selectedReturnWay',
    'set',
    'fill',
  ],
  ({ relaxProps: { choosing, returnReasonList, returnWayList, set, fill, ...chosen } }) => {
    const close = () => set({ choosing: undefined });
    const sheet = (
      kind: typeof choosing,
      title: string,
      data: readonly Option<string>[],
      name: keyof typeof chosen,
    ) => (
      <BottomPanel
        title={title}
        visible={choosing === kind}
        onClose={close}
        style={{ maxHeight: 360, backgroundColor: look.card }}
      >
        <RadioBox
          returnReason
          data={data}
          checked={chosen[name]}
          onCheck={(id) => {
            fill({ [name]: id });
            close();
          }}
        />
      </BottomPanel>
    );
    const reasons = returnReasonList.map(({ id, cause }) => ({ id, name: cause }));
    return (
      <>
        {sheet('state', '货物状态', returnStateList, 'selectedReturnState')}
        {sheet('reason', '选择退货原因', reasons, 'selectedReturnReason')}
        {sheet('way', '退货方式', returnWayList, 'selectedReturnWay')}
      </>
    );
  },
);
