import type { Feature } from '../core/feature';

export default {
  screens: {
    IssueForm: () => require('./tickets/IssueForm').IssueForm,
    SearchTicket: () => require('./tickets/SearchTicket').SearchTicket,
    TicketDetail: () => require('./tickets/TicketDetail').TicketDetail,
    TicketRaising: () => require('./tickets/TicketRaising').TicketRaising,
    BeneficiaryRedressal: () => require('./redressal/BeneficiaryRedressal').BeneficiaryRedressal,
    CSCFeedback: () => require('./feedback/CSCFeedback').CSCFeedback,
    CSCFeedbackCategory: () => require('./feedback/CSCFeedbackCategory').CSCFeedbackCategory,
  },
} satisfies Feature;
