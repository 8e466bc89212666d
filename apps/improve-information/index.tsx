import { Component } from 'react';
import { View } from 'react-native';
import { CacheDecorator } from '~/core/request/cacheDecorator';
import type { ScreenProps } from '~/core/routes';
import { StoreProvider } from '~/core/state/store';
import { theme } from '~/core/theme';
import { RegionPanel } from '~/tykit/biz/account/PersonFields';
import { ReviewNotice, SubmittedNotice } from '~/tykit/biz/account/ReviewNotice';
import { SubmitBar } from '~/tykit/buttons/SubmitBar';
import { FormScroll } from '~/tykit/form/FormScroll';
import { Rows } from '~/tykit/form/Rows';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { Text } from '~/tykit/Text';
import { InformationForm } from './InformationForm';
import { ImproveInformationStore } from './store';

/** Asks for the details of a person who can't log in yet, or shows the state of the review. */
class ImproveInformation extends Component<ScreenProps<'ImproveInformation'>> {
  store!: ImproveInformationStore;

  override componentDidMount() {
    return this.store.init(this.props.route.params.customerId ?? '');
  }
  override componentWillUnmount() {
    this.store.leave();
  }

  override render() {
    const state = this.store.state();
    const [checked, rejectReason] = [state.get('checked'), state.get('rejectReason')];
    const isSubmitted = this.store.isSubmitted();
    return (
      <View style={{ flex: 1, backgroundColor: look.ground }}>
        <Header title="完善账户信息" />
        <FormScroll>
          {isSubmitted ? (
            <SubmittedNotice minutes={state.get('minutes')} />
          ) : checked ? (
            <ReviewNotice
              icon="alert"
              title="您提交的账户信息审核未通过！"
              lines={[
                <>
                  原因是：<Text style={{ color: theme.getThemeColor() }}>{rejectReason}</Text>
                </>,
                '请您修改账户基本信息重新提交。',
              ]}
            />
          ) : (
            <ReviewNotice icon="edit" title="您还需完善账户信息" lines={['才可正常访问']} />
          )}
          {!isSubmitted && (checked === 0 || checked === 2) && (
            <Rows>
              <InformationForm />
            </Rows>
          )}
        </FormScroll>
        {!isSubmitted && <SubmitBar text="提交" onClick={this.store.doPerfect} />}
        {state.get('pickerShow') && (
          <RegionPanel
            detail={state.get('customerDetail')}
            onClose={() => this.store.set({ pickerShow: false })}
            onChoose={(region, areaInfo) => {
              this.store.changeDetail(region);
              this.store.set({ areaInfo });
            }}
          />
        )}
      </View>
    );
  }
}

export default CacheDecorator()(StoreProvider(ImproveInformationStore)(ImproveInformation));
