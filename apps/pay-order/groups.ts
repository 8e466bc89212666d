/** The reason why the state of the group prevents paying; undefined if the order can be paid. */
export function groupFault(status: number | string | undefined): string | undefined {
  const faults: Record<number, string> = {
    6: '拼团活动已失效！',
    7: '存在同一个拼团营销活动处于待成团状态，不可开团！',
    8: '已参同一团活动，不可再参团！',
    10: '已超团结束时长24小时！',
    11: '未达起购数！',
    12: '超出限购数！',
    13: '团长订单-/已作废！',
  };
  const state = Number(status ?? 0);
  return state === 0 || state === 2 ? undefined : (faults[state] ?? '参数信息不正确，请检查参数！');
}
