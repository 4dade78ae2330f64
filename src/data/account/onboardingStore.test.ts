import { useOnboardingStore } from './onboardingStore';

it('empties every later pick when an earlier one is made again', () => {
  const store = useOnboardingStore.getState();
  const pickAll = () => {
    store.setSelectedCountryId(1);
    store.setEducationLevel(2, 'High school');
    store.setGrade(111, '11');
    store.setSelectedExam(31, 'YKS');
    store.setSelectedTrack(311, 'Science');
  };
  const picks = () => {
    const state = useOnboardingStore.getState();
    const { selectedCountryId, selectedLevelId, selectedGradeId, selectedExamId } = state;
    return [
      selectedCountryId,
      selectedLevelId,
      selectedGradeId,
      selectedExamId,
      state.selectedTrackId,
    ];
  };

  pickAll();
  store.setSelectedExam(31, 'YKS');
  expect(picks()).toEqual([1, 2, 111, 31, null]);
  pickAll();
  store.setGrade(111, '11');
  expect(picks()).toEqual([1, 2, 111, null, null]);
  pickAll();
  store.setEducationLevel(2, 'High school');
  expect(picks()).toEqual([1, 2, null, null, null]);
  pickAll();
  store.setSelectedCountry('TR');
  expect(picks()).toEqual([1, null, null, null, null]);
  expect(useOnboardingStore.getState().selectedTrackName).toBe('');
});
