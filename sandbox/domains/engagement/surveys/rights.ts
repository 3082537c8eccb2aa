/** Who may send what: see sandbox/rights.test.ts. */
export default {
  everybody: ['Survey_activeSurveys', 'Survey_survey', 'Survey_dismissSurvey', 'Survey_answerSurvey'],
};
